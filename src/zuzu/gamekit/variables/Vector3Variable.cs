/*
 * Closes the generic variable over Vector3, for the arrays in Variables.
 */
using System.Numerics;

namespace Zuzu;

public class Vector3Variable : Variable<Vector3>;
