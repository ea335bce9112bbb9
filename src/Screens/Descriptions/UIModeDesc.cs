namespace Skirmish.Screens;

/// <summary>Explains how game modes are played and won. If there are several, the player can page through them.</summary>
[ResourceConfig("UI/Battle/ModeDesc/UIModeDesc")]
public sealed class UIModeDesc : UIMenu<UIModeDesc>
{
    private const int Camps = 2;

    public Label Mode;

    /// <summary>One label for each task.</summary>
    public Label[] SuccessCond;

    /// <summary>The parent of the illustration.</summary>
    public SceneNode Root;

    /// <summary>Template of a row. Contains a label.</summary>
    public SceneNode TipsTmpl;
    public SceneNode TipsRoot;

    /// <summary>The buttons that lead to other modes.</summary>
    public SceneNode SwitchNode;

    private GameMode[] _showModes = [];
    private uint _showCamp;
    private int _showIdx;

    /// <param name="camp">Only shows the tasks of this camp. 0 shows all.</param>
    public static void Show(GameMode mode, uint camp) => Show([mode], camp);

    public static void Show(GameMode[] modes, uint camp)
    {
        DestroyInstance();
        ShowPopup().Init(modes, camp);
    }

    [Control] private void OnClickPrev() => ShowMode(-1);

    [Control] private void OnClickNext() => ShowMode(1);

    private void Init(GameMode[] modes, uint camp)
    {
        (_showModes, _showCamp) = (modes, camp);
        SwitchNode.SetActive(modes.Length > 1);
        ShowMode(0);
    }

    private void ShowMode(int offset)
    {
        _showIdx = (_showIdx + offset + _showModes.Length) % _showModes.Length;
        var gameMode = _showModes[_showIdx];
        var mode = (int)gameMode;
        Mode.Text = Texts.Get($"GameMode_{mode}");
        ShowTips(mode);
        ShowTargets(_showCamp == 0 ? AllTargets(gameMode) : CampTargets(gameMode));
        Utility.RemoveAllChild(Root, "");
        ResourceManagerExt.LoadAndInstantiate($"UI/Battle/ModeDesc/UIModeDesc{mode}", Root);
    }

    private void ShowTips(int mode)
    {
        Utility.RemoveAllChild(TipsRoot, "");
        for (var i = 1; Texts.Get($"GameModeDesc_{mode}_{i}") is { Length: > 0 } text; i++)
        {
            var tips = TipsTmpl.Copy();
            tips.SetParent(TipsRoot);
            tips.SetActive(true);
            tips.GetBelow<Label>(inactive: true)!.Text = text;
        }
    }

    private void ShowTargets(IEnumerable<string> targets)
    {
        using var texts = targets.GetEnumerator();
        foreach (var row in SuccessCond)
        {
            row.Text = texts.MoveNext() ? texts.Current : "";
            row.SceneNode.SetActive(row.Text != "");
        }
    }

    /// <summary>The common tasks come first.</summary>
    private IEnumerable<string> AllTargets(GameMode mode) =>
        from camp in Enumerable.Range(0, Camps + 1)
        from row in Enumerable.Range(1, SuccessCond.Length)
        let text = ModeTexts.TaskOf(mode, (uint)camp, row)
        where text != ""
        select text;

    private IEnumerable<string> CampTargets(GameMode mode) =>
        Enumerable.Range(1, SuccessCond.Length).Select(row => ModeTexts.Task(mode, _showCamp, row));
}
