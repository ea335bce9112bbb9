using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Base class of scenes that simulate a player's input in an offline battle.</summary>
public abstract class PlayedBattle : Showcase
{
    private LocalBattle _battle = null!;

    protected sealed override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        _battle = LocalBattle.Open(5, role: 11);
    }

    protected sealed override void OnUpdate()
    {
        if (_battle.Running)
            Play();
    }

    /// <summary>Called in each frame, once the battle runs.</summary>
    protected abstract void Play();
}
