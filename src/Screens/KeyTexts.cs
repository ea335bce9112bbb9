namespace Skirmish.Screens;

/// <summary>Texts about the controls, with the keys of the player's keyboard layout.</summary>
public static class KeyTexts
{
    private static readonly Key[] Keys = [Key.W, Key.A, Key.S, Key.D, Key.Q, Key.E, Key.R, Key.Z, Key.X, Key.C, Key.V];

    public static string Get(string key) => Texts.Get(key, [.. Keys.Select(Keyboard.LabelOf)]);
}
