using Stage;

namespace Zuzu;

/// <summary>A finger that writes must not touch this.</summary>
public sealed class ObstacleObj : Component
{
    protected override void OnPointerEnter(Pointer pointer) => Touch(pointer, "ENTER+++++");

    protected override void OnPointerExit(Pointer pointer) => Touch(pointer, "Delete~~~*****~~~");

    private static void Touch(Pointer pointer, string note)
    {
        if (DrawLine.Instance1 is not { isCanDrawLine: true } pen || !pen.IsWriting(pointer))
            return;
        U.Log(note);
        pen.DeleteLineOnError();
    }
}
