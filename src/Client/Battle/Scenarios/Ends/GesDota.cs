namespace Skirmish.Client;

[GameMode(GameMode.Dota)]
public sealed class GesDota() : GesFallenBase(0.4f);
