namespace Skirmish.Client;

/// <summary>Shows the active buffs of the entity that the player controls, as far as they have an icon.</summary>
public sealed class UIPlayerBuffCtrlItem : UIPlayerCtrlItem
{
    public UIPlayerBuffButton[] Btns;

    protected override void OnAwake() => Refresh();

    protected override void OnLateUpdate() => Refresh();

    private void Refresh()
    {
        var shownCount = 0;
        for (var i = 0; i < CtrlEntity?.Buff.BuffList.Count && shownCount < Btns.Length; i++)
        {
            if (CtrlEntity.Buff.BuffList[i] is { Res.IconId: not 0 } buff)
                Btns[shownCount++].Show(buff);
        }

        for (var i = 0; i < Btns.Length; i++)
            Btns[i].SceneNode.SetActive(i < shownCount);
    }
}
