/*
 * Closes the generic variable over float, for the arrays in Variables.
 */
namespace Zuzu;

public class FloatVariable : Variable<float>;
