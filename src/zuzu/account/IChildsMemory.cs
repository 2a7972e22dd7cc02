namespace Zuzu;

/// <summary>Outlives the scenes and holds what was fetched for the child. When another one comes, it is told to forget that.</summary>
internal interface IChildsMemory
{
    void ForgetChild();
}
