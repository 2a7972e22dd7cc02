/*
 * Replaces C# methods by Lua functions at run time and checks what callers of those methods then
 * get. Each row of data holds a script and a call to make after it has run; the manager runs the
 * script, and the call goes through ordinary C#. The rows cover the conversion of arguments and
 * results, overloads, generics, constructors and non-public members, and the later tests cover
 * errors on both sides.
 */
using Farm;
using Tests.Stage;
using Zuzu;

namespace Tests.Zuzu.App;

/// <summary>Scripts put their functions in the place of methods.</summary>
public sealed class LuaPatchTest : StageTest
{
    /// <summary>
    /// Shared by all rows, since the static data needs it in its delegates. Changes to it outlast a
    /// test.
    /// </summary>
    private static readonly Hen hen = new("Ada") { Eggs = 3 };

    /// <summary>
    /// The call is a delegate because it must not run before the patch is in place. Instance
    /// methods pass self first, static ones don't. Results are fitted to the C# type, so 7.9
    /// becomes the int 7. Several results fill the return value, then ref and out: false, 3 * 2 =
    /// 6, "no roof". A signature or type argument limits the patch, so Eat with a text and
    /// Stall&lt;string&gt; keep their own code. Calling patch without a function brings the method
    /// back.
    /// </summary>
    public static TheoryData<string, Func<object?>, object?> Repairs => new()
    {
        { "patch('Hen', 'Speak', function(self) return self.Name .. '说' end)", () => hen.Speak(), "Ada说" },
        { "patch('Hen', 'Legs', function(hens) return 3 * hens end)", () => Hen.Legs(2), 6 },
        { "patch('Hen', 'get_Eggs', function() return 7.9 end)", () => hen.Eggs, 7 },
        { "patch('Hen', 'get_Mood', function() return CS.Mood.Cross end)", () => hen.Mood, Mood.Cross },
        { "patch('Hen', 'Eat(int)', function(self, grains) return grains + 1 end)", () => hen.Eat("corn"), "corn" },
        { "patch('Hen', 'Weigh', function() end)", () => hen.Weigh(2), null },
        { "patch('Hen', 'Find', function(self, place, steps) return false, steps * 2, 'no ' .. place end)", Find, (false, 6, "no roof") },
        { "patch('Hen', 'Counter', function() return function() return 9 end end)", () => hen.Counter()(), 9 },
        { "patch('Stall<int>', 'Open', function(self, guest) return 'shut' end)", () => new Stall<int>().Open(1) + new Stall<string>().Open("a"), "shutString a" },
        { "patch('Hen', '.ctor()', function(self) self.Log.Add('patched') end)", () => new Hen().Log[^1], "patched" },
        { "patch('Hen', 'Speak', function(self) return self.secret end)", () => hen.Speak(), "behind the roof" },
        { "patch('Hen', 'Speak', function(self) self.Eggs = 5 return self:Whisper(CS.Hen.Legs(1)) end)", () => hen.Speak() + hen.Eggs, "pst 25" },
        { "patch('Hen', 'Speak', function(self) return CS.Hen('Eva').Name .. CS.Barn.Height end)", () => hen.Speak(), "Eva7" },
        { "patch('Hen', 'Speak', function() return 'moo' end) patch('Hen', 'Speak')", () => hen.Speak(), "…cluck" },
    };

    [Theory]
    [MemberData(nameof(Repairs))]
    public void A_script_repairs_a_method(string script, Func<object?> ask, object? answer)
    {
        // One row sets Eggs to 5, so the count is put back before every script.
        hen.Eggs = 3;
        LuaManager.Instance.setLua(script);
        // "pst 25" is "pst 2" followed by 5 eggs. The 2 comes from the unpatched Legs(1); the
        // patch of another row would make it 3 * 1 = 3, so patches must not outlive their test.
        Assert.Equal(answer, ask());
    }

    /// <summary>
    /// Errors of the script arrive as LuaException, while an exception thrown by C# code keeps its
    /// type on the way through. A table can't become the text that Speak returns. Where the message
    /// is empty, only the type is compared.
    /// </summary>
    public static TheoryData<string, Type, string> Faults => new()
    {
        { "function(self) return self.Missing.x end", typeof(LuaException), "chunk:1: cannot access field Missing of userdata<Farm.Hen>" },
        { "function() error('no corn') end", typeof(LuaException), "chunk:1: no corn" },
        { "function() return CS.Fox():Sneak() end", typeof(InvalidOperationException), "" },
        { "function() return {} end", typeof(LuaException), "" },
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void An_error_in_a_patch_reaches_the_caller(string function, Type type, string message)
    {
        LuaManager.Instance.setLua($"patch('Hen', 'Speak', {function})");
        // The patch stays in place after a failure, so every further call has to fail in the same
        // way.
        for (var time = 0; time < 3; time++)
            Assert.StartsWith(message, Assert.Throws(type, hen.Speak).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_script_can_catch_errors_of_the_app()
    {
        // Catching a C# exception a hundred times within one call shows that pcall leaves the
        // script able to go on. "no fault" would come back if one of the calls seemed to succeed.
        LuaManager.Instance.setLua("""
            patch('Hen', 'Speak', function(self)
                for i = 1, 100 do
                    local fine, fault = pcall(function() return CS.Fox():Sneak() end)
                    if fine then return 'no fault' end
                end
                return 'caught'
            end)
            """);
        Assert.Equal("caught", hen.Speak());
    }

    private static object Find()
    {
        var steps = 3;
        // The tuple is evaluated from left to right, so steps and found are read after the call
        // has set them.
        return (hen.Find("roof", ref steps, out var found), steps, found);
    }
}
