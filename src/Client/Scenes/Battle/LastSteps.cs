using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>The end of a battle whose cart is just before its goal.</summary>
public sealed class LastSteps : CartBattle
{
    protected override GameMode Mode => GameMode.Escort;

    protected override FixedEntityConfig GetThing(IntVec2 middle) => Cart(middle, new(-1, 0), new(0, 0));

    protected override void Arrange()
    {
        GameStuff.HostCamp = 1;
        Add(11, -0.5f, -0.8f);
    }
}
