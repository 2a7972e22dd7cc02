using Stage;

namespace Zuzu;

/// <summary>The way back from a lesson part, and a few things that pages do with fields and pictures.</summary>
public static class GlobalFunManager
{
    private static bool partToWorld;

    /// <summary>Keeps <see cref="isPartToWorld"/> from being set.</summary>
    public static bool CantPartToWorld { get; set; }

    /// <summary>The clip of a story that showed its end object last.</summary>
    public static TimeLineControl? timeLineCtrl { get; set; }

    /// <summary>Go back to the page of the lesson after leaving one of its parts.</summary>
    public static bool isPartToWorld
    {
        get => partToWorld;
        set => partToWorld = value && !CantPartToWorld;
    }

    /// <summary>Lets a button bounce when it is pressed.</summary>
    public static void AddAnim_BtnOnClick(Button BtnTemp) => BtnTemp.Object.Need<Anim_OnBtnClick>();

    /// <summary>A number from begin up to, but not including, end; never the one that is not wanted.</summary>
    public static int GetRandomNumber(int beginNum, int endNum, int dontNum)
    {
        var drawn = dontNum;
        while (drawn == dontNum)
            drawn = ToolKit.Random(beginNum, endNum);
        return drawn;
    }

    /// <summary>Whether every field is filled in; else the index of the first that is not.</summary>
    public static bool CheckInputIsNotEmpty(List<Field> inputFields, out int emptyIndex)
    {
        var empty = inputFields.FindIndex(field => field.Text == "");
        emptyIndex = Math.Max(empty, 0);
        return empty < 0;
    }

    /// <summary>The field before this one, where the caret goes when it has nothing left to erase; the first one stays.</summary>
    public static SceneObject OnDeleteInputSelectBefore(List<Field> nowInputList, SceneObject nowInput)
    {
        var place = nowInputList.FindIndex(field => field.Object == nowInput);
        if (place >= 0)
            U.Log("哈哈哈哈。。。。" + place);
        return place > 0 ? nowInputList[place - 1].Object : nowInput;
    }

    /// <summary>The picture in a Base64 text; an empty one when there is none in it.</summary>
    public static Art Base64StringToTexture2D(string base64)
    {
        var bytes = new byte[base64.Length];
        if (Convert.TryFromBase64String(base64, bytes, out var length) && Art.Decode("base64", bytes[..length]) is { } picture)
            return picture;
        Log.Error("a Base64 text holds no picture");
        return Art.Blank();
    }

    /// <summary>A copy of a picture that holds its own pixels, and so outlives the bundle that it came from.</summary>
    public static Art DeCompress(Art source) => Art.Decode(source.Name, source.ToPng())!;

    /// <summary>A picture as a JPEG file in Base64.</summary>
    public static string Texture2DToBase64(Art t2d) => Convert.ToBase64String(t2d.ToJpeg());
}
