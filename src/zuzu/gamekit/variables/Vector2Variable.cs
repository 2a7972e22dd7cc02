/*
 * Closes the generic variable over Vector2, for the arrays in Variables.
 */
using System.Numerics;

namespace Zuzu;

public class Vector2Variable : Variable<Vector2>;
