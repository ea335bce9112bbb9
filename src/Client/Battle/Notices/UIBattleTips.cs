namespace Skirmish.Client;

/// <summary>The event list: messages about kills and other events. Each line stays for some seconds, the newest is on top.</summary>
public sealed class UIBattleTips : Component
{
    private const double ShowTime = 4;

    /// <summary>A ring buffer of lines. Line number k is stored at index k modulo its length.</summary>
    public UIBattleTipsItem[] Items;

    private int _addCnt;
    private int _removeCnt;

    private UIBattleTipsItem Oldest => Items[_removeCnt % Items.Length];

    /// <summary>Preloads the portraits of these fighters.</summary>
    public static void Warmup(IEnumerable<uint> roles)
    {
        foreach (var role in roles)
            IconSpriteManager.Get(IconSpriteType.RolePortrait, role);
    }

    /// <summary>Adds a message in the style of a side.</summary>
    public void AddTips(uint camp, string text) => Add(null, null, camp, text);

    public void AddTips(BattlePlayer player, string text) => Add(player, null, player.CampId, text);

    public void AddTips(BattlePlayer p1, BattlePlayer p2, string text) => Add(p1, p2, p1.CampId, text);

    public void Clear()
    {
        _removeCnt = _addCnt;
        foreach (var item in Items)
            item.Group.Alpha = 0;
    }

    protected override void OnCreate() => Clear();

    protected override void OnUpdate()
    {
        if (_removeCnt < _addCnt && Clock.RealTime - Oldest.InitTime > ShowTime)
            HideOldest();
    }

    private void Add(BattlePlayer? p1, BattlePlayer? p2, uint camp, string text)
    {
        if (!Enabled || GameStuff.IsCatchingUp)
            return;
        if (_addCnt - _removeCnt >= Items.Length)
            HideOldest();

        var item = Items[_addCnt++ % Items.Length];
        item.SceneNode.Index = 0;
        item.Init(p1, p2, camp, text, Clock.RealTime);
    }

    private void HideOldest()
    {
        Oldest.Group.Alpha = 0;
        _removeCnt++;
    }
}
