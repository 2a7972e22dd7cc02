/*
 * Remembers one stack frame and builds a line for the log from it. The first tag runs Init, which
 * picks the caller; later tags change only the message, while File and Method come from the same
 * frame again.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Stage;

namespace Zuzu;

/// <summary>For debugging: names the place from which it was first tagged. That stack is kept for all later tags.</summary>
public static class C_CatchException
{
    private static StackFrame? caller;

    public static string File { get; private set; } = "";
    public static string Method { get; private set; } = "";
    public static string MessageTag { get; private set; } = "";
    public static bool isInited { get; private set; }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Init()
    {
        // File names and line numbers need debug symbols; without them File is empty and the line
        // is 0.
        var frames = new StackTrace(fNeedFileInfo: true).GetFrames();
        // Skips the frames of this class, however many overloads lie between, and stops at the
        // nearest outside caller.
        caller = Array.Find(frames, frame => frame.GetMethod()?.DeclaringType != typeof(C_CatchException));
        isInited = true;
    }

    /// <summary>Tags with the number of the line.</summary>
    public static void TagNow()
    {
        // Must come first: it runs Init if needed, and it empties MessageTag, which the line
        // number then fills.
        TagNow("");
        MessageTag = $"{caller?.GetFileLineNumber()}";
    }

    public static void TagNow(int len) => TagNow($"{len}");

    public static void TagNow(string messageTag)
    {
        if (!isInited)
            Init();
        (File, Method, MessageTag) = (Path.GetFileName(caller?.GetFileName()) ?? "", caller?.GetMethod()?.Name ?? "", messageTag);
    }

    public static void CatchThenDebugNow()
    {
        TagNow();
        Log.Info(OutputCatchInfo());
    }

    public static string OutputCatchInfo() => $"{File}.{Method}()---msg  :{MessageTag}";
}
