/*
 * Closes the generic variable over string, whose value may be null.
 */
namespace Zuzu;

public class StringVariable : Variable<string>;
