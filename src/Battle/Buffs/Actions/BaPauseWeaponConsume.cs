/*
 * Pauses clip consumption in OnStart and resumes it in OnStop; an owner without a weapon
 * controller is left alone.
 */
namespace Skirmish.Battle;

/// <summary>The owner's attacks use no ammunition.</summary>
[ResMeta(typeof(BaPauseWeaponConsumeMeta))]
public sealed class BaPauseWeaponConsume : BuffAction<BaPauseWeaponConsumeMeta>
{
    protected override void OnStart() => Owner.WeaponCtrl?.PauseClipConsume();
    protected override void OnStop() => Owner.WeaponCtrl?.ResumeClipConsume();
}

public class BaPauseWeaponConsumeMeta;
