namespace Skirmish.Battle;

public readonly record struct SkinnedWarmupId(uint SkinId, uint Id);
