namespace Zuzu;

/// <summary>The data hub: what the server says about the user, the lessons and the words of the app.</summary>
public partial class DataManager : SingleFramework<DataManager>;
