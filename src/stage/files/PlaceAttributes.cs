using System.Numerics;

namespace Stage;

/// <summary>The attributes of an element that are the object's own.</summary>
internal static class PlaceAttributes
{
    public static readonly string[] Names = ["name", "at", "size", "turn", "scale", "anchor", "pivot", "visible", "tag", "layer", "order"];

    /// <summary>Sets one of them; false when it is another attribute.</summary>
    public static bool Set(SceneObject target, string name, string value)
    {
        switch (name)
        {
            case "name":
                target.Name = value;
                break;
            case "at":
                var parts = value.Split(',');
                target.At = parts.Length == 3 ? new(Values.Number(parts[0]), Values.Number(parts[1])) : Values.Pair(value);
                if (parts.Length == 3)
                    target.Depth = Values.Number(parts[2]);
                break;
            case "size":
                target.Size = Values.Pair(value);
                break;
            case "turn":
                target.Turn = Values.Number(value);
                break;
            case "scale":
                target.Scale = Values.Pair(value);
                break;
            case "anchor":
                (target.AnchorMin, target.AnchorMax) = Anchors(value);
                break;
            case "pivot":
                target.Pivot = Values.Pair(value);
                break;
            case "visible":
                target.Visible = (bool)Values.Read(value, typeof(bool));
                break;
            case "tag":
                target.Tag = value;
                break;
            case "layer":
                target.Layer = value;
                break;
            case "order":
                target.Order = (int)Values.Read(value, typeof(int));
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>A corner ("top-left"), "stretch", a side with "-stretch", or two points "0,0 1,0.5".</summary>
    private static (Vector2 Min, Vector2 Max) Anchors(string text)
    {
        if (text == "stretch")
            return (Vector2.Zero, Vector2.One);
        if (text.EndsWith("-stretch", StringComparison.Ordinal))
        {
            var side = Values.Pair(text[..^"-stretch".Length]);
            return side.X == 0.5f ? (side with { X = 0 }, side with { X = 1 }) : (side with { Y = 0 }, side with { Y = 1 });
        }
        var points = text.Split(' ');
        var first = Values.Pair(points[0]);
        return (first, points.Length == 2 ? Values.Pair(points[1]) : first);
    }
}
