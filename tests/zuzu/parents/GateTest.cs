using System.Numerics;
using Stage;
using Start;
using Tests.App;
using Zuzu;

namespace Tests.Zuzu.Parents;

public sealed class GateTest : AppTest
{
    private int passes;

    private string[] Numbers => [.. Enumerable.Range(0, 4).Select(place => Read($"{Gate.Panel}/ImageGroup/{place}/Number"))];

    [Fact]
    public void OnlyTheRightNumberHeldForThreeSecondsPasses()
    {
        Ask();
        Engine.Current.Clock.Scale = 0;
        var first = Numbers;
        var right = Gate.Button(Visit, right: true);
        Hold(right, 2.9);
        Assert.Equal(first, Numbers);
        Assert.Equal(0, Get<Picture>($"{right}/Mask").Amount);

        Hold(Gate.Button(Visit, right: false), 3.1);
        Assert.Empty(first.Intersect(Numbers));
        Assert.Equal(0, passes);
        Assert.Equal("叁零伍", NumeralLock.GetCHNCharacters("305"));

        Gate.Pass(Visit);
        Assert.Equal((1, null), (passes, VerifyPager_New.Inst));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void ASecondFingerDoesNotEndAHoldButSlidingOffDoes(bool slidesOff, int passed)
    {
        Ask();
        var input = Engine.Current.Input;
        var (right, other) = (Spot(right: true), Spot(right: false));
        input.Down(1, right);
        Wait(1);
        input.Down(2, other);
        Wait(0.2);
        input.Up(2, other);
        if (slidesOff)
            input.Move(1, right + new Vector2(0, 150));
        Wait(2);
        Assert.Equal(passed, passes);
    }

    [Fact]
    public void EscapeClosesItAndItsActionIsForgotten()
    {
        Ask();
        Visit.Hand.Press(Key.Escape);
        Assert.Null(VerifyPager_New.Inst);
        VerifyPager_New.simpleShow();
        Gate.Pass(Visit);
        Assert.Equal((0, false), (passes, Sees(Gate.Panel)));
    }

    [Fact]
    public void ItGoesOnWhenAllNumbersAreUsedUp()
    {
        Ask();
        for (var draw = 0; draw < 460; draw++)
        {
            Get<Button>($"{Gate.Panel}/Btn_Refresh").Click();
            Assert.Equal(4, Numbers.Distinct().Count());
        }
    }

    [Fact]
    public void ItsTwinKeepsTheActionWhenClosed()
    {
        const string panel = "Gate/RestVerifyPage/RestVerifyPager/Panel/Image";
        Open("gallery/RestVerifyPager");
        Tap("Open");
        RestVerifyPager.Instance!.CallBack_Complete = () => passes++;
        Wait(0.5);
        Tap($"{panel}/Btn_Close");
        Tap("Open");
        Assert.Equal(3, Read($"{panel}/Text_Num").Length);
        Gate.Pass(Visit, panel);
        Assert.Equal((1, false), (passes, Sees(panel)));
    }

    private void Ask()
    {
        Open("gallery/Pickers");
        VerifyPager_New.Ask(() => passes++);
        Wait(0.5);
    }

    private Vector2 Spot(bool right) => Visit.Hand.FindSpot(Get<Picture>(Gate.Button(Visit, right)).Object)!.Value;
}
