namespace Zuzu;

/// <summary>An item without a fixed role.</summary>
public class GenericGameItem : GameItem
{
    public override string IdentifierBase => "GenericGameItem";
    public override string IdentifierBasePrefs => "GGI";
}
