/*
 * Closes the generic variable over bool, for the arrays in Variables.
 */
namespace Zuzu;

public class BoolVariable : Variable<bool>;
