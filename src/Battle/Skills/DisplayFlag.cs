/*
 * Gives each display option its own bit, so one value can combine several: 17 is UseTranformDir
 * with HideIndicator.
 */
namespace Skirmish.Battle;

[Flags]
public enum DisplayFlag
{
    None = 0,
    UseTranformDir = 1,
    CtrlWeaponDir = 2,
    DontAdjustCamera = 4,
    CheckBlock = 8,
    HideIndicator = 16,
    NoAutoAim = 32,
    VaildWhenNoTarget = 64,
    ShowAttackTargetIcon = 128,
    ShowIndicatorInMiniMap = 256,
}
