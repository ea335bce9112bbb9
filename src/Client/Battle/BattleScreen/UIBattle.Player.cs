namespace Skirmish.Client;

/// <content>
/// Passes the local player and the entity that they control to all widgets. Every widget loses the old entity before any widget loses
/// the player, and has the new player before any widget gets the new entity.
/// </content>
public sealed partial class UIBattle
{
    private BattlePlayer? _player;
    private Entity? _entity;

    private void SetCtrlPlayer(BattlePlayer? player)
    {
        if (player == _player)
            return;

        SetCtrlEntity(null);
        _player?.CtrlEntityChangeCallback -= OnCtrlEntityChange;
        foreach (var item in _items)
            item.Player = null;

        _player = player;
        if (player == null)
            return;

        foreach (var item in _items)
            item.Player = player;
        player.CtrlEntityChangeCallback += OnCtrlEntityChange;
        SetCtrlEntity(player.CtrlEntity);
    }

    private void OnCtrlEntityChange(BattlePlayer player, Entity? newEnt) => SetCtrlEntity(newEnt);

    private void SetCtrlEntity(Entity? ent)
    {
        if (ent == _entity)
            return;

        foreach (var item in _items)
            item.CtrlEntity = null;
        _entity = ent;
        foreach (var item in _items)
            item.CtrlEntity = ent;
    }
}
