/*
 * Keeps the magazine's round count and times its refill. An empty magazine is itself the reloading
 * state: Consume takes the last round and calls ReloadClip, UpdateFrame then runs UpdateReload
 * until the recovery time has passed, and FillClip ends the state by restoring the count.
 */
namespace Skirmish.Battle;

/// <content>The magazine.</content>
public partial class Weapon
{
    private const float ReloadVolume = 0.5f;

    private int _reloadTimeMs;

    /// <summary>0 if the weapon has no magazine.</summary>
    public virtual int ItemCountPerClip => AttrModifies[(int)WeaponAttrType.ClipCount].IntValue;
    public int LeftItemCount { get; private set; }
    public bool IsReloading => ItemCountPerClip >= 1 && LeftItemCount == 0;
    /// <summary>
    /// A fixed-point fraction: 500 ms of a 1000 ms recovery gives half of FixedMath.One. It is back
    /// at 0 once the magazine is full, because FillClip clears the timer.
    /// </summary>
    public long ReloadProgress => FixedMath.Quotient(_reloadTimeMs * FixedMath.One, BaseWeaponMeta.RecoverTimeMs);

    /// <summary>Discards the remaining ammunition, and starts to reload.</summary>
    public virtual void ReloadClip()
    {
        LeftItemCount = 0;
        _reloadTimeMs = 0;
        PlayReloadAudio();
    }

    public virtual void ReloadClipImmediately()
    {
        FillClip();
        PlayReloadAudio();
    }

    /// <summary>Subclasses call this when an attack is actually fired.</summary>
    protected virtual void Consume()
    {
        // Without a magazine the count is not touched, so such a weapon does not enter the
        // reloading state.
        if (!Ctrl.ConsumeClip || ItemCountPerClip < 1 || LeftItemCount < 1)
            return;

        LeftItemCount--;
        if (LeftItemCount == 0)
            ReloadClip();
    }

    protected void UpdateReload()
    {
        if (!IsReloading)
            return;

        _reloadTimeMs += FrameSynchr.MsPerFrame;
        if (_reloadTimeMs >= BaseWeaponMeta.RecoverTimeMs)
            FillClip();
    }

    private void FillClip()
    {
        _reloadTimeMs = 0;
        LeftItemCount = ItemCountPerClip;
    }

    private void PlayReloadAudio()
    {
        if (BaseWeaponMeta.ReloadClipAudio.Length == 0)
            return;

        BattleHost.View.Sound(new SoundCall(BaseWeaponMeta.ReloadClipAudio, Entity.SkinId)
        {
            On = Entity,
            ForHost = true,
            Volume = ReloadVolume,
        });
    }
}
