using Stage;

namespace Zuzu;

/// <summary>Lets the gallery show the two faces of the rest page at any hour.</summary>
public sealed class RestSample : Component
{
    public void Rest() => RestPager.Open().Rest();

    public void Sleep() => RestPager.Open().Sleep();
}
