namespace Skirmish.Client;

[GameMode(GameMode.Moba)]
public sealed class GesMoba() : GesFallenBase(1);
