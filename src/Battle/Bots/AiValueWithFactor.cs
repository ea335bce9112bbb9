namespace Skirmish.Battle;

/// <summary>A value that depends on the level: the value at level 0, and the difference at <see cref="AiPlayer.MaxAiLevel"/>.</summary>
public struct AiValueWithFactor(int val, int factor)
{
    public int Val = val;
    public int Factor = factor;

    public readonly int GetVal(int curLvl) => Val + curLvl * Factor / AiPlayer.MaxAiLevel;
}
