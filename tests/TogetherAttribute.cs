namespace Tests;

/// <summary>One process runs all tests of the class: they share what is dear to start, like a browser.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class TogetherAttribute : Attribute;
