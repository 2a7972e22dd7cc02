/*
 * Checks when pictures are loaded, how long they stay in memory, and what is shown and reported
 * when one is missing, broken or too big. Album plays a bundle that lists more than it can deliver
 * and counts how often it hands out a good picture. The tests add it to a library, run frames or
 * wait until the work is done, and then look at the state of the Art or at a pixel through Colour.
 */
using System.Buffers.Binary;
using SkiaSharp;
using Stage;
using Zuzu;

namespace Tests.Stage.Drawing;

public sealed class ArtTest : StageTest
{
    /// <summary>A bundle with a green picture, a broken one, and scenes that show them.</summary>
    private sealed class Album : Shelf
    {
        /// <summary>
        /// Counts leaf and lawn only; asking for a broken or lost picture leaves it as it is.
        /// </summary>
        public int Reads { get; private set; }
        public override string Name => "album";
        public override IReadOnlyList<string> Paths => [];

        public override byte[]? Read(string path)
        {
            switch (path)
            {
                case "pictures.tsv":
                    // torn and lost are listed like the good ones, so they fail only when their
                    // bytes are wanted. The name gone, which a test asks for, is not listed at
                    // all.
                    return "leaf\t100\t100\t0\t0\t0\t0\t1\ntorn\t100\t100\t0\t0\t0\t0\t1\nlost\t100\t100\t0\t0\t0\t0\t1\n"u8.ToArray()
                        .Concat("lawn\t1000\t1000\t0\t0\t0\t0\t1\n"u8.ToArray()).ToArray();
                case "pictures/torn.png":
                    return [1, 2, 3];
                case "pictures/lost.png":
                    throw new InvalidDataException("the bundle is damaged here");
                case "pictures/leaf.png" or "pictures/lawn.png":
                    Reads++;
                    using (var leaf = new SKBitmap(100, 100))
                    {
                        leaf.Erase(SKColors.Green);
                        return leaf.Encode(SKEncodedImageFormat.Png, 100).ToArray();
                    }
                case "templates/tree.xml":
                    return """<Object><Picture name="Leaf" art="leaf"/></Object>"""u8.ToArray();
                case "scenes/wood.xml":
                    return """<Scene><Use template="tree"/></Scene>"""u8.ToArray();
                default:
                    return null;
            }
        }
    }

    [Fact]
    public void ASceneThatComesInTheBackgroundHasItsPicturesReady()
    {
        var album = new Album();
        Engine.Library.Add(album);
        var load = Engine.Scenes.LoadInBackground("wood");
        // Keeps the load from finishing, so that the test can see what has been done before the
        // scene is shown.
        load.Hold = true;
        while (Engine.Busy)
            Frames(1);
        // Nothing is left to do by now, so these frames show that the load waits at 0.9 because it
        // is held.
        Frames(3);
        Assert.Equal((0.9f, false, 1), (load.Progress, load.Done, album.Reads));

        load.Hold = false;
        Frames(2);
        Assert.Equal(SKColors.Green, Colour(960, 540));
        // Still one read: the picture on the screen is the one fetched while the load was held.
        Assert.Equal((1f, true, 1), (load.Progress, load.Done, album.Reads));
    }

    [Fact]
    public void ABigPictureIsForgottenAfterTheLastObjectThatHasItAndComesAgain()
    {
        Engine.Library.Add(new Album());
        using var display = new HeadlessDisplay(960, 540);
        var (projector, lawn) = (new Projector(Engine, display), Engine.Library.Art("lawn"));
        // The hidden object counts as well: the picture stays when the first one goes, and is
        // given up only after the second.
        var (first, hidden) = (Put(), Put());
        hidden.Visible = false;
        Assert.True(IsHeldAfter(first.Remove));
        Assert.False(IsHeldAfter(hidden.Remove));

        Put();
        Assert.Equal(SKColors.Green, Colour(960, 540));

        SceneObject Put() => Engine.Scenes.Make("Lawn").Add<Picture>(picture => picture.Art = lawn).Object;

        bool IsHeldAfter(Action change)
        {
            change();
            // Forgetting takes time, so the change is followed by 120 frames, each run and drawn,
            // before the picture is looked for.
            for (var frame = 0; frame < 120; frame++)
            {
                Engine.Frame();
                projector.Draw();
            }
            return lawn.IsInMemory;
        }
    }

    [Theory]
    [InlineData("torn", true)]
    [InlineData("gone", true)]
    [InlineData("torn", false)]
    [InlineData("gone", false)]
    [InlineData("lost", true)]
    public void WhatIsMissingOrBrokenIsLoudWhileDevelopingAndReportedOnce(string art, bool development)
    {
        // Development is set when an engine is made, so the test needs one of its own.
        using var engine = new Engine(new Engine.Settings { Shelves = [new Album()], Development = development });
        var missed = new List<string>();
        engine.Library.OnMiss += missed.Add;
        // Two objects share the missing picture, so that a single entry in missed proves that it
        // is reported once and not per object.
        foreach (var name in new[] { "a", "b" })
        {
            var target = engine.Scenes.Make(name);
            target.Add<Picture>().Art = engine.Library.Art(art);
            target.Size = new(100);
        }
        engine.Frame();
        // The objects are 100 wide around the middle at (960, 540), so this point, 25 to the right
        // and 25 up, lies inside them.
        Assert.Equal(development ? SKColors.Magenta : SKColors.Black, Colour(engine, 985, 515));
        Assert.StartsWith($"pictures/{art} is ", Assert.Single(missed));
    }

    [Fact]
    public void APictureThatNobodyNeedsGivesItsMemoryBackAtOnce()
    {
        Engine.Library.Add(new Album());
        var leaf = Engine.Library.Art("leaf");
        var coarse = leaf.Pixels(0.5f)!;
        // The fine picture is made in the background, so the test waits for it before asking for
        // its pixels.
        while (!leaf.Prepare(1).IsCompleted)
            Thread.Sleep(1);
        var fine = leaf.Pixels(1)!;
        // A handle of 0 means that SkiaSharp has released the image: the coarse one went when the
        // fine one took its place.
        Assert.Equal((0, 100), (coarse.Handle, fine.Width));
        leaf.Forget();
        Assert.Equal(0, fine.Handle);
        // Forgetting is not final; the next request brings the picture back in full size.
        Assert.Equal(100, leaf.Pixels(1)!.Width);
    }

    [Theory]
    [InlineData(4000, true)]
    [InlineData(60000, false)]
    public void APictureThatClaimsToBeHugeIsNone(int side, bool isPicture)
    {
        // a small picture whose head is changed: its size stands at 16, the check of the head at 29
        var file = Art.Blank().ToPng();
        // A PNG holds its width and, four bytes on, its height with the highest byte first.
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(16), side);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(20), side);
        using var check = new Crc32();
        // The check covers the four letters of the chunk's type and its 13 bytes of data, so 17
        // from 12 on. With the old check the file could be refused as damaged, whatever its size.
        check.ComputeHash(file, 12, 17).CopyTo(file, 29);
        Assert.Equal(isPicture, Art.Decode("claim", file) != null);
    }

    private SKColor Colour(int x, int y) => Colour(Engine, x, y);

    private static SKColor Colour(Engine engine, int x, int y)
    {
        using var picture = SKBitmap.FromImage(engine.Screen.Photograph());
        return picture.GetPixel(x, y);
    }
}
