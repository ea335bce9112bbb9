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
        foreach (var buff in CtrlEntity?.Buff.BuffList ?? [])
        {
            if (buff.Res.IconId != 0 && used < Btns.Length)
                Btns[used++].Show(buff);
        }

        for (var i = 0; i < Btns.Length; i++)
            Btns[i].SceneNode.SetActive(i < used);
    }
}
