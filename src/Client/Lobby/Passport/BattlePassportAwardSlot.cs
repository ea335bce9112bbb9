namespace Skirmish.Client;

/// <summary>An award of the passport. It shakes while it can be claimed.</summary>
public sealed class BattlePassportAwardSlot : Component
{
    private const float ShakeInterval = 1.25f;

    public UIAwardItem Item;
    public SceneNode ObjGet;
    public SceneNode ObjLock;

    private eBPLvAwdsState _state;
    private Action<BattlePassportAwardSlot>? _onClaim;

    /// <param name="isLocked">True if the award requires the golden passport.</param>
    public void Show(IReadOnlyList<Msg.Award> awards, eBPLvAwdsState state, bool isLocked, Action<BattlePassportAwardSlot> onClaim)
    {
        _onClaim = onClaim;
        Item.SceneNode.SetActive(awards.Count > 0);
        if (awards.Count > 0)
            Item.InitAward(awards[0], OnClick);
        ObjGet.SetActive(state == eBPLvAwdsState.CanGet);

        // Shows whether this award was claimed, not whether the player owns the item.
        UIUtility.SetActive(Item.ObjGot, state == eBPLvAwdsState.Got);
        ObjLock.SetActive(isLocked && awards.Count > 0);
        if (_state == state)
            return;
        _state = state;
        CancelDelays();
        if (state == eBPLvAwdsState.CanGet)
            Delay(Shake, 0, ShakeInterval);
    }

    private void Shake() => SceneNode.Get<ClipPlayer>()!.Play("Shake");

    private void OnClick(UIAwardItem item, Msg.Award award)
    {
        if (_state == eBPLvAwdsState.CanGet)
            _onClaim!(this);
        else
            item.Explain();
    }
}
