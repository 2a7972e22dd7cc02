namespace Zuzu;

/// <summary>Captions about the class teacher, who has another title at some stages of the app.</summary>
public sealed class TeacherText : TextsInTurn
{
    protected override void OnShown()
    {
        if (DataManager.Instance.IsSmallApp)
            allcontent = allcontent.ConvertAll(static caption => caption.Replace("班主任", "助教老师"));
        base.OnShown();
    }
}
