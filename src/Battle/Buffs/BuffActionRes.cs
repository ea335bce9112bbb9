namespace Skirmish.Battle;

/// <summary>One action of a buff level.</summary>
public class BuffActionRes : KindRes<BuffAction>;
