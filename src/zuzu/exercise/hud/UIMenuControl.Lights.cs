using System.Globalization;
using Stage;

namespace Zuzu;

/// <content>How far the child is: the lesson's energy, and a lamp for each task.</content>
public sealed partial class UIMenuControl
{
    [Child("LevelEnergy/Img_energyFill")] private Picture _image_levelEnergyFill = null!;
    [Child("LevelEnergy/Text_AllLvEnergy")] private Label _Text_AllLvEnergy = null!;
    [Child("LevelEnergy/Text_NowLvEnergy")] private Label _Text_NowLvEnergy = null!;
    [Child("ScoreGroup/Score")] private Label _worldScore = null!;
    [Child("TaskNumTip/taskLayout")] private SceneObject _trans_taskNumTip = null!;
    [Child("TaskNumTip/Image_obj")] private SceneObject _obj_TaskLight = null!;

    private readonly List<SceneObject> _list_TaskLight = [];

    /// <summary>The number of the last lamp that went on.</summary>
    public int nowTaskIndex { get; private set; }

    public void SetLevelEnergy()
    {
        var lesson = GameManager.Instance?.Worlds.Selected;
        var target = lesson?.LevelScoreTargetCountTotal() ?? 0;
        var reached = lesson?.Levels?.Selected is { ismonster: true }
            ? lesson.LevelMonsterScoreCountTotal()
            : lesson?.LevelScoreCountTotal() ?? 0;
        _Text_NowLvEnergy.Text = _worldScore.Text = reached.ToString(CultureInfo.InvariantCulture);
        _Text_AllLvEnergy.Text = target.ToString(CultureInfo.InvariantCulture);
        _image_levelEnergyFill.Amount = target > 0 ? (float)reached / target : Math.Sign(reached);
    }

    /// <summary>Makes lamps until there are so many.</summary>
    public void AddLight(int count, bool isDestory)
    {
        if (isDestory)
        {
            _list_TaskLight.Clear();
            nowTaskIndex = 0;
            foreach (var lamp in _trans_taskNumTip.Children.ToArray())
                lamp.Remove();
        }
        while (_list_TaskLight.Count < count)
        {
            var lamp = _obj_TaskLight.Copy(_trans_taskNumTip);
            lamp.Visible = true;
            _list_TaskLight.Add(lamp.Children[0]);
        }
    }

    /// <summary>Switches on a lamp, counted from 0.</summary>
    public void LoadNextLight(int index)
    {
        U.Log("ligth...xxxxxxxxxx" + index);
        if (index < 0 || index >= _list_TaskLight.Count)
            return;
        nowTaskIndex = index + 1;
        _list_TaskLight[index].Visible = true;
    }

    public void OpenEndLight() => LoadNextLight(_list_TaskLight.Count - 1);
}
