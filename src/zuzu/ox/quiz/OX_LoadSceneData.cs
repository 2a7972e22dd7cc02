using Stage;

namespace Zuzu;

/// <summary>Marks the scene of the quiz, which unlike the other runners has one look only.</summary>
public sealed class OX_LoadSceneData : Component;
