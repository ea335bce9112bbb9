namespace Skirmish.Client;

/// <summary>A player's score, shown above their fighter in the colour of its side.</summary>
public sealed class ScoreHud : PrefabInstance<ScoreHud>
{
    public TextRenderer ScoreText;
    [Optional] public CampColorizer? Colorizer;

    public int Score
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ScoreText.Text = $"x {value}";
        }
    } = -1;

    public uint Camp
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ScoreText.OutlineColor = CampColors.Of(value);
            if (Colorizer)
                Colorizer.CampId = value;
        }
    }
}
