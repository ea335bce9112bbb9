namespace Skirmish.Battle;

/// <content>The magazine.</content>
public partial class Weapon
{
    private const float ReloadVolume = 0.5f;

    private int _reloadTimeMs;

    /// <summary>0 for a weapon without magazine.</summary>
    public virtual int ItemCountPerClip => AttrModifies[(int)WeaponAttrType.ClipCount].IntValue;
    public int LeftItemCount { get; private set; }
    public bool IsReloading => ItemCountPerClip >= 1 && LeftItemCount == 0;
    public long ReloadProgress => FixedMath.Quotient(_reloadTimeMs * FixedMath.One, BaseWeaponMeta.RecoverTimeMs);

    /// <summary>Throws the rest away and begins the full reload time.</summary>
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

    /// <summary>Called by the kinds when an attack really fires.</summary>
    protected virtual void Consume()
    {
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
