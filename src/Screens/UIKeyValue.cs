namespace Skirmish.Screens;

/// <summary>A row with a name and a value.</summary>
public sealed class UIKeyValue : Component
{
    public Label Key;
    public Label Value;
}
