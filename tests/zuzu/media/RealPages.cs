using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Stage;
using Start;

namespace Tests.App;

/// <summary>Plays the page that is open in the real browser. That has a clock of its own, so this waits by that.</summary>
public sealed class RealPages(Visit visit)
{
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(55);

    private static readonly Lazy<Chromium> Shared = new(StartBrowser);

    /// <summary>For the settings of a test; all tests share it.</summary>
    public static Chromium Browser => Shared.Value;

    public WebView? View => visit.App.Engine.Scenes.First<WebView>();

    /// <summary>Taps an element of the page with a finger.</summary>
    public void Touch(string selector)
    {
        var middle = Value($$"""
            (part => {
              if (part.id != "back") part.scrollIntoView({ block: "center" });
              const box = part.getBoundingClientRect();
              return new Promise(done => requestAnimationFrame(() => requestAnimationFrame(() =>
                done(`${box.x + box.width / 2},${innerHeight - box.y - box.height / 2}`))));
            })(document.querySelector("{{selector}}"))
            """).Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        var (input, at) = (visit.App.Engine.Input, new Vector2(middle) * WebView.UnitsOfAPixel);
        input.Down(1, at);
        input.Up(1, at);
        visit.Hand.Wait(0.1);
    }

    /// <summary>Taps the button that closes the page, once it is there.</summary>
    public void Confirm(string button)
    {
        Await($"document.querySelector('{button}')?.offsetWidth > 0");
        Touch(button);
        Until(() => View == null, "the close");
    }

    public string Value(string script)
    {
        string? value = null;
        View!.Run(script, text => value = text);
        Until(() => value != null, script);
        return value!;
    }

    public void Await(string condition) => Until(() => View is { Shown: true } && Value(condition) == "True", condition);

    public void Until(Func<bool> condition, string what)
    {
        var time = Stopwatch.StartNew();
        for (visit.Hand.Frame(); !condition(); visit.Hand.Frame())
        {
            Assert.True(time.Elapsed < Patience, $"waited in vain for {what}");
            Thread.Sleep(10);
        }
    }

    private static Chromium StartBrowser()
    {
        var browser = Browsers.Find()
            ?? throw new InvalidOperationException("these tests need a browser; tools/setup installs one");
        browser.Patience = Patience;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => browser.Dispose();
        return browser;
    }
}
