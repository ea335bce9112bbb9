namespace Skirmish.Battle;

/// <summary>Takes damage before the hit points do. Whoever made it owns it.</summary>
public sealed class HpShield : LinkNode<HpShield>
{
    public bool Active;
    public long Val;
    public Action? UseOutCallback;

    public void NotifyUseOut() => UseOutCallback?.Invoke();
}
