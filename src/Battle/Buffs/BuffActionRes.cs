namespace Skirmish.Battle;

/// <summary>One action of a buff's level.</summary>
public class BuffActionRes : KindRes<BuffAction>;
