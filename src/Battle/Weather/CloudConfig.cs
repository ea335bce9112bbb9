namespace Skirmish.Battle;

public class CloudConfig
{
    public bool Enable;
    public FixedRange Density = new(2_500, 5_000);
    public FixedRange Scale = new(1_000_000, 2_000_000);
    public FixedRange Speed = new(250_000, 500_000);

    /// <summary>The probability that a cloud causes lightning, checked at random intervals of <see cref="LtnItvl"/> milliseconds.</summary>
    public long LtnProb;
    public IntRange LtnItvl = new(2000, 4000);
}
