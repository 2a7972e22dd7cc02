using Stage;

namespace Zuzu;

// Components that a scene may carry and that do nothing.
public sealed class LevelsUiManager : Component;
public sealed class PEDestoryTimed : Component;
public sealed class NewBehaviourScript : Component;
public sealed class OnSelected : Component;
public sealed class Validate : Component;
public sealed class GameResManager : Component;
