namespace Skirmish.Client;

/// <summary>Shows a different node for each level of the buff.</summary>
public sealed class BemLvlCtrl : BuffEffectModifier
{
    /// <summary>Keeps the nodes of lower levels visible.</summary>
    public bool Cumulate;

    public SceneNode[] LvlNodes = [];

    protected override void OnInitialize()
    {
        Buff.RefreshCallback += Refresh;
        Refresh();
    }

    protected override void OnUninitialize() => Buff.RefreshCallback -= Refresh;

    private void Refresh()
    {
        for (var i = 0; i < LvlNodes.Length; i++)
            LvlNodes[i].SetActive(Cumulate ? i < Buff.Lvl : i == Buff.Lvl - 1);
    }
}
