/*
 * On creation, gathers the IExecOrder components, sorts them, and calls UniteAwake on all before
 * the first UniteStart.
 */
namespace Zuzu;

/// <summary>Sets up the ordered components of its scene, once: of each class the first.</summary>
public sealed class ExecutionPipeline : SingleFramework<ExecutionPipeline>
{
    public List<IExecOrder> lstExecuteOrders { get; } = [];

    public void GetPipelineLstInfo()
    {
        var found = C_FindObjectsEX.Instance.FindComponentsWithT<IExecOrder>();
        // An object with several steps may turn up repeatedly; the check by class name drops the
        // repeats.
        foreach (var step in found.SelectMany(each => each.Object.Components).OfType<IExecOrder>())
            if (!lstExecuteOrders.Exists(known => known.GetType().Name == step.GetType().Name))
                lstExecuteOrders.Add(step);
    }

    public void ExecutingPipeline()
    {
        // Higher numbers run first, 10 before 5; equal numbers have no guaranteed order.
        lstExecuteOrders.Sort(static (one, other) => other.ExecuteOrderNum.CompareTo(one.ExecuteOrderNum));
        lstExecuteOrders.ForEach(static step => step.UniteAwake());
        lstExecuteOrders.ForEach(static step => step.UniteStart());
    }

    protected override void OnCreated()
    {
        GetPipelineLstInfo();
        ExecutingPipeline();
    }
}
