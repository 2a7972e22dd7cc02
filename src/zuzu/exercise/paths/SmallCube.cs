using Stage;

namespace Zuzu;

/// <summary>A blocked cell: a stroke that touches it is wrong.</summary>
public sealed class SmallCube : Component
{
    private Part7_DrawLineManager _drawLineManager = null!;

    protected override void OnCreated() => _drawLineManager = Object.Above<Part7_DrawLineManager>()!;

    protected override void OnPointerEnter(Pointer pointer) => Touch(pointer);

    protected override void OnPointerExit(Pointer pointer) => Touch(pointer);

    private void Touch(Pointer pointer)
    {
        if (_drawLineManager.IsDrawnBy(pointer))
            _drawLineManager.DrawWrong();
    }
}
