using System.Numerics;
using SkiaSharp;
using Stage;

namespace Zuzu;

/// <summary>A cube on the ground. It waits unseen below its place until its question is over.</summary>
public abstract class RisingCube : TrackCube
{
    /// <summary>So many cubes of a track are there before anybody has answered.</summary>
    protected const int ShownFromStart = 3;

    private const double FadeSeconds = 0.09, RiseSeconds = 0.1;

    private Vector2 place;

    /// <summary>It is a gap.</summary>
    public bool IsEmptyCube { get; protected set; }

    /// <summary>The sum in columns that it carries on the child's track.</summary>
    public CubeItem_shuInfo? Cube_ShuInfo { get; set; }

    public Vector2 Centre => CenterPosTrans.WorldAt;

    protected abstract IQuestionColours Colours { get; }

    /// <summary>Gives it its place in the track, and puts it so far below.</summary>
    protected void Put(Vector2 inTrack, float below) => Object.At = (place = inTrack) - new Vector2(0, below);

    /// <summary>Writes a sum in columns, given with its blanks, on the card that it has.</summary>
    protected void WriteColumns(string question, bool isNormalParkour)
    {
        NumText.Object.Visible = false;
        Cube_ShuInfo = new(Object);
        Cube_ShuInfo.SetShowText(question, isNormalParkour);
        Cube_ShuInfo.SetTextColor(Colours.NowUnUsedQuestionColor);
        Cube_ShuInfo.SetAnsTextColor(SKColors.Red);
    }

    /// <summary>Appears and rises into the track.</summary>
    protected void Rise()
    {
        Sprite.Enabled = true;
        Sprite.FadeTo(1, FadeSeconds).OwnedBy(this);
        Object.MoveTo(place, RiseSeconds).OwnedBy(this).Then(() =>
        {
            NumText.Ink = Colours.NowUsedQuestionColor;
            Cube_ShuInfo?.SetTextColor(Colours.NowUsedQuestionColor);
        });
    }
}
