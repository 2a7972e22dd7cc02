namespace Zuzu;

/// <summary>How a segment follows the finger: around its middle, along its length, or at a touch.</summary>
public enum FillMethod { Radial, Linear, Point }

/// <summary>Which side of its rectangle a straight segment runs along.</summary>
public enum ShapeType { Horizontal, Vertical }

public enum BelongToStrokes { stroke_1, stroke_2 }
