namespace Skirmish.Battle;

/// <summary>A view that shows nothing, for battles without display and sound.</summary>
public sealed class NoView : IBattleView, IEntityView, IWarmup
{
    public static readonly NoView Instance = new();

    private NoView()
    {
    }

    public IEntityView CreateEntityView(Entity entity) => this;
    public IVisual? Attach(object owner) => null;

    public void Effect(in EffectCall call) { }
    public void Effect(FnArtEffectMeta effect, Entity on, Entity by) { }
    public uint Sound(in SoundCall call) => 0;
    public void StopSound(uint handle) { }
    public void Shake(in ShakeCall call) { }

    public void Damage(ComGameUnit unit, in AttackInfo info) { }
    public void Heal(ComGameUnit unit, long amount, Entity? causer) { }
    public void Score(Entity entity, int score) { }
    public void Text(TextKind kind, string key, Entity? about, int ms) { }
    public void MapMark(Vector2d pos, string path, int ms) { }
    public void Signal(BattlePlayer player, int id) { }
    public void PosSignal(BattlePlayer player, int x, int y) { }
    public void Expression(BattlePlayer player, int id) { }
    public void RoleRefused(BattlePlayer player) { }

    public void PreInitialize(Entity entity, EntityRes res, EntityCreateInfo info) { }
    public void Initialize() { }
    public void OnEntityStateChange() { }
    public void OnTransformChange() { }
    public void Uninitialize() { }
    public void PostUninitialize() { }

    public void PlayAnim(AnimPlayInfo anim) { }
    public void StopAnim(string name, AnimLayer layer) { }
    public void PlayAttackAnim(int trick, int ms) { }
    public void AddAnimOverride(string src, string dest) { }
    public void RemoveAnimOverride(string src, string dest) { }

    public void ChangePerformerRes(PerformerChangeNode node) { }
    public void RevertPerformerRes(PerformerChangeNode node) { }

    public void Art(string path, uint skin, int copies) { }
    public void Sound(string path, uint skin) { }
    public void Performer(ResMetaPerformer res, uint skin) { }
    public void SkillIcon(uint id) { }
    public void BuffIcon(uint id) { }
}
