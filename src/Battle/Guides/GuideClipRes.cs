namespace Skirmish.Battle;

/// <summary>One step of a guide.</summary>
public class GuideClipRes : GuideKindRes<GuideClipMeta>;
