namespace Skirmish.Battle;

public class RainConfig
{
    public bool Enable;
    public FixedRange Density = new(250_000, 1_000_000);
}
