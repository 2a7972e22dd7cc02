using System.Numerics;
using SkiaSharp;
using Stage;
using Topten.RichTextKit;

namespace Tests.Stage.Texts;

public sealed class LabelTest : StageTest
{
    [Theory]
    [InlineData("1 + 2", "1 + 2")]
    [InlineData("<color=#FF0000>1</color> < 2", "#ffff0000:1| < 2")]
    [InlineData("<size= 55>a<size=20>b</size>c</size>d", "55:a|20:b|55:c|d")]
    [InlineData("<color=red><size=9>a</color>b</size>", "#ffff0000,9:a|9:b")]
    [InlineData("a<b>c <color=##1>d", "a<b>c <color=##1>d")]
    public void TagsCutATextIntoRuns(string text, string runs) =>
        Assert.Equal(runs, string.Join('|', TaggedText.Read(text).Select(run =>
            string.Join(',', new object?[] { run.Ink, run.Size }.Where(value => value != null)) is { Length: > 0 } look ? $"{look}:{run.Text}" : run.Text)));

    /// <summary>The merry font has an angular 0 and a 口 that children cannot tell from a box.</summary>
    [Theory]
    [InlineData("20以内 第1节", "20:plain|以内 第:merry|1:plain|节:merry")]
    [InlineData("你好", "你好:merry")]
    [InlineData("口算酷跑", "口:plain|算酷跑:merry")]
    public void TitlesTakeWhatLooksLikeABoxFromTheTextFont(string title, string pieces)
    {
        var (plain, merry) = (Fonts.Cut("a", Font.Text).Single().Family, Fonts.Cut("a", Font.Title).Single().Family);
        Assert.NotEqual(plain, merry);
        Assert.Equal(pieces, string.Join('|', Fonts.Cut(title, Font.Title).Select(piece => $"{piece.Text}:{(piece.Family == merry ? "merry" : "plain")}")));
    }

    [Theory]
    [InlineData("先学完这一课，再来玩。", "先学完这一课，再来玩。")]
    [InlineData("先学完这一节新的课，再来玩吧！", "先学完这一节新的课，|再来玩吧！")]
    [InlineData("学完了，再来挑战，再来学习吧！", "学完了，再来挑战，|再来学习吧！")]
    [InlineData("这里现在没有网络, 请再来试一次!", "这里现在没有网络, |请再来试一次!")]
    [InlineData("一二三四五六七八九十一二三", "一二三四五六七八九十|一二三")]
    public void CentredLinesEndWhereTheSentencePauses(string text, string lines)
    {
        var block = new TextBlock { FontMapper = Engine.Library.Fonts };
        block.AddText(text, new Style { FontSize = 20 });
        var letter = block.MeasuredWidth / text.Length;
        block.MaxWidth = 12.5f * letter;
        TextLines.BreakAtPauses(block, letter / 2);
        Assert.Equal(lines, string.Join('|', block.Lines.Select(line => text.Substring(line.Start, line.Length))));
    }

    [Fact]
    public void ItMeasuresWrapsAndShrinks()
    {
        Show("""<Label name="A" text="one two three four five six" textSize="40"/>""");
        var label = Find("A").Get<Label>()!;
        var line = label.Measure(0);
        var wrapped = label.Measure(line.X / 2);
        Assert.True(wrapped.X <= line.X / 2 && wrapped.Y > 1.9f * line.Y);
        Assert.Equal(line, Find("A").Extent);
        label.Text += " seven";
        Assert.True(Find("A").Extent.X > line.X);

        Find("A").Size = new(200, 60);
        label.Shrink = true;
        Assert.Equal(0, RedBeyond(new(200, 60)));
        label.Shrink = false;
        Assert.True(RedBeyond(new(200, 60)) > 50);

        int RedBeyond(Vector2 box)
        {
            label.Ink = SKColors.Red;
            using var surface = SKSurface.Create(new SKImageInfo(1920, 1080));
            Engine.Painter.Paint(surface, 1920, 1080);
            using var picture = SKBitmap.FromImage(surface.Snapshot());
            var count = 0;
            for (var x = 700; x < 1220; x++)
                for (var y = 400; y < 680; y++)
                    if (picture.GetPixel(x, y).Red > 128 && (Math.Abs(x - 960) > box.X / 2 + 2 || Math.Abs(y - 540) > box.Y / 2 + 2))
                        count++;
            return count;
        }
    }
}
