/*
 * Closes the generic variable over int, for the arrays in Variables.
 */
namespace Zuzu;

public class IntVariable : Variable<int>;
