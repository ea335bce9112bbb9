using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The hall with each of its hints in turn, beside the door that it is about.</summary>
public sealed class Hints : LobbyOverHall
{
    private const float Each = 3;

    private static readonly (string Door, string Text)[] All =
        [("CharmsDoor", "Guide_Charm"), ("FightersDoor", "Guide_Glow"), ("TasksDoor", "Guide_Task")];

    private SceneNode? _mark;
    private int _shown = -1;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Who has played a little finds all doors.
        SelfPlayerInfo.Instance.PlayerInfo.ModeInfos[0] = new(RoundCount: 9, WinCount: 4, Unlike: false);
    }

    protected override void OnUpdate()
    {
        var index = (int)(Clock.Time / Each) % All.Length;
        if (index == _shown)
            return;
        _shown = index;
        Utility.SafeDestroy(_mark);
        _mark = ResourceManagerExt.LoadAndInstantiate(GcWaitSkillBtnClickMeta.Effect, SceneNode.Find(All[index].Door));
        if (_mark)
            _mark.LocalPosition += new Vector3(0, 12, 0);
        UIGuideIconTips.Show(Pivot.LeftBottom, new(16, 176), Texts.Get(All[index].Text), left: false);
    }

    protected override void OnDestroy() => UIGuideRoot.DestroyInstance();
}
