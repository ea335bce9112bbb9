/*
 * Tells the battle screen, if it exists, to hide its items for guides.
 */
namespace Skirmish.Client;

public sealed class GcBattleUIItemsHide : GuideAction<GcBattleUIItemsHideMeta>
{
    protected override void Act()
    {
        if (UIBattle.HasInstance)
            UIBattle.Instance.HideItemsForGuide();
    }
}
