/*
 * Hides skill buttons by index, through a method that GcSkillBtnShow shares to show them.
 */
namespace Skirmish.Client;

public sealed class GcSkillBtnHide : GuideAction<GcSkillBtnHideMeta>
{
    /// <summary>Ignores indices without a button.</summary>
    public static void SetActive(int[] buttons, bool active)
    {
        if (!UIBattle.HasInstance)
            return;
        foreach (var index in buttons)
        {
            // ElementAtOrDefault gives null for -1 or an index past the end, where an indexer
            // would throw.
            if (UIBattle.Instance.Skill.SkillButtons.ElementAtOrDefault(index) is { } button)
                button.SceneNode.SetActive(active);
        }
    }

    protected override void Act() => SetActive(Meta.Btns, false);
}
