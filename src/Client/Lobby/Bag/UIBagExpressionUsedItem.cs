namespace Skirmish.Client;

/// <summary>A slot for an emote that the player can use in battles.</summary>
public sealed class UIBagExpressionUsedItem : Component
{
    public Image Icon;
    public SceneNode ObjEmpty;

    private uint _expressionId;
    private Action<uint>? _callback;

    /// <param name="bShake">True while the player chooses the emote to replace.</param>
    public void Init(uint id, Action<uint> cb, bool bShake)
    {
        (_expressionId, _callback) = (id, cb);
        Icon.SceneNode.SetActive(id != 0);
        Icon.Sprite = id == 0 ? null : AwardIcons.IconOf(new() { Type = Msg.ITEMTYPE.Expression, Para = { (int)id } });
        ObjEmpty.SetActive(id == 0);
        SlotAnimation.Shake(SceneNode, id != 0 && bShake);
    }

    [Control]
    private void OnClick() => _callback?.Invoke(_expressionId);
}
