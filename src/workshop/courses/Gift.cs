namespace Workshop;

/// <summary>What a child gets for the fights of a lesson.</summary>
public sealed record Gift(string Name, string Picture, string Voice)
{
    public IEnumerable<string> Files => [Media.PictureFile(Picture), Media.VoiceFile(Voice)];
}
