/*
 * Uses the lane panel unchanged for the MOBA mode.
 */
namespace Skirmish.Client;

[ModeUI]
[GameMode(GameMode.Moba)]
[ResourceConfig("UI/Battle/Mode/UIMobaModeInfo")]
public sealed class UIMobaModeInfo : UILaneModeInfo<UIMobaModeInfo, MobaModeConfig>;
