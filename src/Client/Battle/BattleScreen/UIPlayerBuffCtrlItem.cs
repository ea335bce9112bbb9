namespace Skirmish.Client;

/// <summary>What strengthens or weakens the player's role at the moment: each buff that has an icon.</summary>
public sealed class UIPlayerBuffCtrlItem : UIPlayerCtrlItem
{
    public UIPlayerBuffButton[] Btns;

    protected override void OnAwake() => Refresh();

    protected override void OnLateUpdate() => Refresh();

    private void Refresh()
    {
        var used = 0;
        for (var i = 0; i < CtrlEntity?.Buff.BuffList.Count && used < Btns.Length; i++)
        {
            if (CtrlEntity.Buff.BuffList[i] is { Res.IconId: not 0 } buff)
                Btns[used++].Show(buff);
        }

        for (var i = 0; i < Btns.Length; i++)
            Btns[i].SceneNode.SetActive(i < used);
    }
}
