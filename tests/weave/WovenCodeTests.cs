using System.Reflection;
using System.Runtime.CompilerServices;
using Farm;
using Zuzu;

namespace Tests.Weave;

/// <summary>What weaving leaves behind is code that the runtime accepts, and that does what was written.</summary>
[Collection("stage")]
public sealed class WovenCodeTests
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.Static | BindingFlags.Instance;

    [Theory]
    [InlineData(typeof(Hen))]
    [InlineData(typeof(Statics))]
    [InlineData(typeof(WovenCodeTests))]
    public void Every_method_compiles(Type member)
    {
        var methods = member.Assembly.GetTypes().Select(Closed).SelectMany(type => type.GetMembers(Declared)).OfType<MethodBase>()
            .Where(method => !method.IsAbstract && !method.ContainsGenericParameters && method.GetMethodBody() != null);
        Assert.Empty(methods.Select(FaultOf).OfType<string>());
    }

    [Fact]
    public async Task Rarer_shapes_of_code_work_as_written()
    {
        for (var run = 0; run < 2; run++)
        {
            Statics.Reset();
            var left = 0;
            var yard = new Yard<string>("hen") + "cat";
            yard.Left += _ => left++;
            yard.Place(1) = "dog";
            yard[^1] = "cow";

            Assert.Equal((3, 3), (yard.Wander(2), left));
            Assert.Equal(["cat", "dog", "cat", "cow"], yard.Some(..).ToArray());
            Assert.Equal(8, yard.Count(3, "abc", "d", "e"));
            Assert.Equal("cat 7 in 4", await yard.Meet(7));
            Assert.Equal("yard of String", Yard<string>.Sign);
            Assert.Equal(new Yard<string>.Guest("Mo", 6), new Yard<string>.Guest("Mo").Older());
            Assert.Equal((0, 18), (Yard<string>.Corner.None.Sum, Yard<string>.Corner.Last.Sum));
            Yard<string>.Corner.Last = default;
        }
    }

    private static Type Closed(Type type)
    {
        if (!type.IsGenericTypeDefinition)
            return type;
        try
        {
            return type.MakeGenericType([.. type.GetGenericArguments().Select(_ => typeof(string))]);
        }
        catch (ArgumentException)
        {
            return type; // takes other classes only
        }
    }

    private static string? FaultOf(MethodBase method)
    {
        try
        {
            RuntimeHelpers.PrepareMethod(method.MethodHandle, method.DeclaringType is { IsGenericType: true } type
                ? [.. type.GetGenericArguments().Select(argument => argument.TypeHandle)]
                : null);
            return null;
        }
        catch (Exception error) when (error is InvalidProgramException or MissingMemberException or BadImageFormatException)
        {
            return $"{method.DeclaringType}.{method}: {error.Message}";
        }
    }
}
