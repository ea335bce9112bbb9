using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The lobby's main screen with each of its hints in turn.</summary>
public sealed class Hints : MainScreenScene
{
    private const float SecondsEach = 3;

    private static readonly (string Button, string Text)[] All =
        [("CharmsButton", "Guide_Charm"), ("FightersButton", "Guide_Glow"), ("TasksButton", "Guide_Task")];

    private SceneNode? _mark;
    private int _shown = -1;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Beginners do not see all buttons.
        SelfPlayerInfo.Instance.PlayerInfo.ModeInfos[0] = new(RoundCount: 9, WinCount: 4, Unlike: false);
    }

    protected override void OnUpdate()
    {
        var index = (int)(Clock.Time / SecondsEach) % All.Length;
        if (index == _shown)
            return;
        _shown = index;
        Utility.SafeDestroy(_mark);
        _mark = ResourceManagerExt.LoadAndInstantiate(GcWaitSkillBtnClickMeta.Effect, SceneNode.Find(All[index].Button));
        if (_mark)
            _mark.LocalPosition += new Vector3(0, 12, 0);
        UIGuideIconTips.Show(Pivot.LeftBottom, new(16, 176), Texts.Get(All[index].Text), left: false);
    }

    protected override void OnDestroy() => UIGuideRoot.DestroyInstance();
}
