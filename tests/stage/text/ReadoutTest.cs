using SkiaSharp;
using Stage;

namespace Tests.Stage.Texts;

public sealed class ReadoutTest : StageTest
{
    [Fact]
    public void ARunningNumberIsDrawnWithoutAllocating()
    {
        Show("""<Readout name="Time" size="400,100" textSize="60"/>""");
        var time = Find("Time").Get<Readout>()!;
        using var surface = SKSurface.Create(new SKImageInfo(480, 270));
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Run()
        {
            for (var hundredths = 1200; hundredths < 1260; hundredths++)
            {
                time.Value = hundredths / 100f;
                Engine.Painter.Paint(surface, 480, 270);
            }
        }
    }
}
