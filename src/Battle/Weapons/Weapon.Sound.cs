namespace Skirmish.Battle;

/// <content>The looping sound of beam weapons.</content>
public partial class Weapon
{
    private const float BeamVolume = 0.5f;

    // The handle of the sound. 0 if none is playing.
    private uint _sound;

    protected void StartSound(string key)
    {
        if (key.Length > 0)
        {
            _sound = BattleHost.View.Sound(
                new SoundCall(key, Entity.SkinId) { On = Entity, By = Entity, Loop = true, Volume = BeamVolume });
        }
    }

    protected void StopSound()
    {
        if (_sound != 0)
            BattleHost.View.StopSound(_sound);

        _sound = 0;
    }
}
