/*
 * Checks that a card with OnePicture is drawn from a kept picture while it slides, and that this
 * never shows in the result. The constructor builds the card in a list and hangs a Counted on its
 * badge, whose count tells whether the card's content was drawn again. Slide moves the card and
 * draws a frame each time, and the tests then compare the screen with one drawn anew.
 */
using System.Numerics;
using SkiaSharp;
using Stage;

namespace Tests.Stage.Draw;

/// <summary>A card that slides through the window of a list.</summary>
public sealed class OnePictureTest : RedrawTest
{
    /// <summary>
    /// Tests set its count to zero after the warm-up, so that only later draws are counted.
    /// </summary>
    private readonly Counted counted;

    public OnePictureTest()
    {
        Show("""
            <Mask name="List" size="600,600">
              <Picture name="Card" at="400,0" size="400,400" ink="#FFFFFFC0">
                <With><OnePicture/></With>
                <Mask name="Window" at="0,80" size="300,160" round="40"><Picture name="Cover" size="500,500" ink="#00FF00"/></Mask>
                <Label name="Name" at="0,-80" text="12" textSize="80"/>
                <Picture name="Badge" at="200,200" size="80,80" ink="#FF0000"/>
                <Picture name="Panel" size="100,100" ink="#0000FF" order="5"/>
              </Picture>
              <Picture name="Neighbour" size="60,600" ink="#FFFF00"/>
            </Mask>
            """);
        counted = Find("List/Card/Badge").Add<Counted>();
        // Brings the card from 400 to 320, partly inside the list, which ends at 300, and gives it
        // a few frames in motion before a test begins.
        Slide(4);
    }

    [Fact]
    public void ACardThatSlidesIsNotDrawnAgainAndLooksTheSame()
    {
        counted.Drawn = 0;
        Slide(20);
        Assert.Equal(0, counted.Drawn);
        AssertLooksAsIfDrawnAnew();
        // The card is now at -80 and its badge at 120. A press must find the badge where it is
        // now, not where it was when the picture was made.
        Assert.Same(Find("List/Card/Badge"), Engine.Painter.Hit(Find("List/Card/Badge").ScreenAt));
    }

    [Fact]
    public void ACardThatGrowsAndTurnsIsDrawnOnceMoreWhenItRests()
    {
        Slide(16);
        var card = Find("List/Card");
        Find("List/Card/Name").Get<Label>()!.Text = "34";
        counted.Drawn = 0;
        // Grows the card from a tenth to 1.4 times its size and turns it by one degree a frame, so
        // that no two frames are alike.
        for (var frame = 1; frame <= 14; frame++)
        {
            (card.Scale, card.Turn) = (new(frame / 10f), frame);
            Draw();
        }
        Assert.Equal(2, counted.Drawn); // as it was changed, and for its picture
        AssertLooksAsIfDrawnAnew(butFor: 8000); // its edges are soft meanwhile
        // Nothing changes in this frame, so the card is at rest, and the comparison after it
        // allows no difference.
        Draw();
        AssertLooksAsIfDrawnAnew();
    }

    [Theory]
    [InlineData("text")]
    [InlineData("ink")]
    [InlineData("hidden")]
    [InlineData("moved")]
    [InlineData("window")]
    [InlineData("list")]
    [InlineData("faded")]
    [InlineData("shrunk away")]
    public void WhatChangesMeanwhileIsSeen(string change)
    {
        // Sixteen steps of 20 bring the card from 320 to 0, the middle of the list.
        Slide(16);
        switch (change)
        {
            case "text": Find("List/Card/Name").Get<Label>()!.Text = "34"; break;
            case "ink": Find("List/Card/Window/Cover").Get<Picture>()!.Ink = SKColors.Purple; break;
            case "hidden": Find("List/Card/Name").Visible = false; break;
            case "moved": Find("List/Card/Name").At += Vector2.UnitY; break;
            case "window": Find("List/Card/Window").Size = new(200, 160); break;
            case "list": Find("List").Size = new(300, 300); break;
            // This case and "list" change what is around the card, while the others change the
            // card or something in it.
            case "faded": Find("List").Add<Group>().Opacity = 0.5f; break;
            case "shrunk away": Find("List/Card").Scale = Vector2.Zero; break;
        }
        // Compares after each of three moving frames, as an old picture could also come back a
        // frame or two after the change.
        for (var frame = 0; frame < 3; frame++)
        {
            Slide(1);
            AssertLooksAsIfDrawnAnew();
        }
    }

    private void Slide(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            Find("List/Card").At -= new Vector2(20, 0);
            Draw();
        }
    }
}
