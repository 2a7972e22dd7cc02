namespace Tests.Stage;

/// <summary>Tests that reset the app's static fields: one after the other, and none beside them.</summary>
[CollectionDefinition("stage", DisableParallelization = true)]
public sealed class StageCollection;
