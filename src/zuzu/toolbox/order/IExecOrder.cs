namespace Zuzu;

/// <summary>A component that an <see cref="ExecutionPipeline"/> sets up.</summary>
public interface IExecOrder
{
    /// <summary>The highest comes first.</summary>
    int ExecuteOrderNum { get; }

    void UniteAwake();

    /// <summary>Comes when all have had their <see cref="UniteAwake"/>.</summary>
    void UniteStart();
}
