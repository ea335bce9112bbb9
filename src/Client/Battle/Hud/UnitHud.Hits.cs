namespace Skirmish.Client;

/// <content>
/// Shows damage as a number at the end of the health bar, and healing as another number there. Amounts that follow each other quickly are
/// added up in one number, so that numbers do not pile up over names and fighters.
/// </content>
public sealed partial class UnitHud
{
    // Seconds for which a player is marked after hitting the local player.
    private const double AttackerMarkSeconds = 1.5;

    // Seconds during which further amounts are added to the same number.
    private const double SumSeconds = 2;

    // Seconds after the last change for which other bars avoid the number.
    private const double AvoidSeconds = 2.5;

    // Scale of the numbers while the camera follows no player.
    private const float SpectatorScale = 0.7f;

    // The distance between the two numbers, in scene units.
    private static readonly Vector3 NumberOffset = new(1.2f, 0, 0);

    public SceneNode LostNode;
    public SceneNode GainedNode;

    /// <summary>Marks players who have hit the local player.</summary>
    [Optional] public SceneNode? AttackerMark;

    private SummedNumber _lost, _gained;
    private double _attackerMarkEndTime;

    /// <summary>The number gets the template of the latest kind of damage.</summary>
    public void ShowLoss(string template, long amount) => _lost.Add(LostNode, template, amount);

    public void ShowGain(string template, long amount) => _gained.Add(GainedNode, template, amount);

    private void MarkAttacker(Entity? attacker)
    {
        foreach (var bar in PlayerBars)
        {
            if (bar != this && attacker?.OwnerPlayer is { } player && bar._unit!.Entity.OwnerPlayer == player)
                bar._attackerMarkEndTime = Clock.Time + AttackerMarkSeconds;
        }
    }

    private void UpdateHitDisplay()
    {
        if (_gained.IsShownAt(GainedNode))
            GainedNode.LocalPosition = LostNode.LocalPosition + (_lost.IsShownAt(LostNode) ? NumberOffset : Vector3.Zero);
        if (AttackerMark)
            AttackerMark.SetActive(Clock.Time < _attackerMarkEndTime);
    }

    private struct SummedNumber
    {
        private FloatText? _text;
        private string? _template;
        private long _amount;
        private double _startTime;
        private double _changeTime;

        public readonly bool ReservesSpace => Clock.RealTime < _changeTime + AvoidSeconds;

        /// <summary>Checks the parent, because a number that has faded out was returned to its pool and may be in use elsewhere.</summary>
        public readonly bool IsShownAt(SceneNode parent) => _text && _text.SceneNode.Parent == parent;

        public void Add(SceneNode parent, string template, long amount)
        {
            var isShown = IsShownAt(parent);
            var isContinued = isShown && Clock.RealTime < _startTime + SumSeconds;
            if (!isContinued)
                (_amount, _startTime) = (0, Clock.RealTime);
            _amount += amount;
            _changeTime = Clock.RealTime;
            var text = Utility.ToCachedString(_amount);
            // A critical hit stays highlighted while plain damage is added.
            var keepsStyle = template == _template || (template, _template) is (GameStuff.PlainDamageText, GameStuff.CritDamageText);
            if (isContinued && keepsStyle)
            {
                _text!.Grow(text);
                return;
            }

            _template = template;
            if (isShown)
                _text!.Destroy(usePool: true);
            _text = FloatText.Begin(template, text, parent, Vector3.Zero);
            if (!_text)
                return;
            _text.SceneNode.SetLayer(Layers.Default);
            if (GameStuff.LockPlayer == null)
                _text.SceneNode.LocalScale = new(SpectatorScale);
        }

        /// <summary>Leaves the number in the scene, so that it can still be read after the unit was removed.</summary>
        public void Detach(SceneNode parent)
        {
            if (IsShownAt(parent))
                _text!.SceneNode.SetParent(null, keepWorld: true);
            this = default;
        }
    }
}
