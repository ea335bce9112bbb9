using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A player with items, two pages of charms, and all kinds of buffs. The tooltip of each icon opens in turn.</summary>
public sealed class ItemsAndBuffs : BattlePage
{
    private const float SecondsEach = 2;

    private const uint SneezingPowder = 305;

    private static readonly uint[] Buffs = [1101, 1201, 1301, 401, 9001, 9003];

    private readonly double _begin = Clock.Time;
    private int _hovered = -1;

    protected override bool HasPlayers => true;

    protected override void ChangeMap(GameCreateInfo info)
    {
        var player = info.PlayerDatas[0];
        player.PropList.Add(new(0, new() { Id = 1, Count = 3 }));
        player.PropList.Add(new(1, new() { Id = 2, Count = 1 }));
        player.CrystalPages.Add(new() { Id = 1, Name = "Left pocket", Crystals = [new(1, 1), new(9, 3), new(10, 2)] });
        player.CrystalPages.Add(new() { Id = 2, Crystals = [new(3, 1), new(5, 1), new(8, 5)] });
    }

    protected override void Arrange()
    {
        GameWorld.Instance.GameCamera.RemoveLockTarget(this);
        UIBattle.Instance.SceneNode.SetActive(true);
        UIBattle.Instance.GetPlayerCtrlItem<UIPropCtrlItem>()!.ItemsRoot.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (GameStuff.HostEntity is not { Unit.IsAlive: true } hero)
            return;
        hero.GetComponent<ComPropPackage>()!.PickProp(SneezingPowder);
        foreach (var buff in Buffs)
        {
            if (!hero.Buff.HasBuff(buff))
                hero.Buff.AddBuff(buff, 0, hero, 1, 0);
        }
        HoverNext();
    }

    protected override void OnDestroy()
    {
        Pointers.Release(Vector2.Zero);
        base.OnDestroy();
    }

    private void HoverNext()
    {
        var icons = UIBattle.Instance.CtrlItemRoot.GetAllBelow<Component>()
            .Where(icon => icon is ExplainedIcon or UIPropItemButton).ToList();
        var icon = (int)((Clock.Time - _begin) / SecondsEach) % icons.Count;
        if (icon == _hovered)
            return;
        _hovered = icon;
        Pointers.Release(Vector2.Zero);
        Pointers.Press(Canvas.PixelOf(icons[icon].SceneNode));
    }
}
