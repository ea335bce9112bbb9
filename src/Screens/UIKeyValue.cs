namespace Skirmish.Screens;

/// <summary>A name with what it comes to.</summary>
public sealed class UIKeyValue : Component
{
    public Label Key;
    public Label Value;
}
