namespace Skirmish.Client;

/// <summary>A value of one player, with their share of the team's total.</summary>
public sealed class BattleShareBar : Component
{
    public Label TxtValue;
    public Slider SldShare;

    public void Show(uint value, long total)
    {
        SldShare.Value = total == 0 ? 0 : (float)value / total;
        TxtValue.Text = $"{Util.NumberToString(value)} · {SldShare.Value * 100:0}%";
    }
}
