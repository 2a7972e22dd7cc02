/*
 * Closes the generic variable over SKColor, for the arrays in Variables.
 */
using SkiaSharp;

namespace Zuzu;

public class ColorVariable : Variable<SKColor>;
