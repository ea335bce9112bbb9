namespace Skirmish.Screens;

/// <summary>Texts about what the player does in a battle. They name the keys as they are on his own keyboard.</summary>
public static class KeyTexts
{
    private static readonly Key[] Told = [Key.W, Key.A, Key.S, Key.D, Key.Q, Key.E, Key.R, Key.Z, Key.X, Key.C, Key.V];

    public static string Get(string key) => Texts.Get(key, [.. Told.Select(Keyboard.SignOf)]);
}
