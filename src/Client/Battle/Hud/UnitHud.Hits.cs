namespace Skirmish.Client;

/// <content>
/// Shows lost health at the end of the bar, and healed health behind it. Amounts that follow each other quickly are added up in one
/// number, so that numbers do not pile up over names and fighters.
/// </content>
public sealed partial class UnitHud
{
    // Seconds for which a player is marked after hitting the local player.
    private const double AttackerMarkSeconds = 1.5;

    // Seconds during which further amounts are added to the same number.
    private const double Moment = 2;

    // Seconds for which other bars leave room for the number.
    private const double Fresh = 2.5;

    // Scale of the numbers while no player is followed.
    private const float OthersScale = 0.7f;

    // Scene units.
    private static readonly Vector3 NumberOffset = new(1.2f, 0, 0);

    public SceneNode LostNode;
    public SceneNode GainedNode;

    /// <summary>Marks players who have hit the local player.</summary>
    [Optional] public SceneNode? FoeNode;

    private Sum _lost, _gained;
    private double _attackerUntil;

    /// <param name="replaceTemplate">If true, a number that is already shown switches to this template.</param>
    public void ShowLoss(string template, long amount, bool replaceTemplate) => _lost.Add(LostNode, template, amount, replaceTemplate);

    public void ShowGain(string template, long amount) => _gained.Add(GainedNode, template, amount, replaceTemplate: false);

    private void MarkAttacker(Entity? attacker)
    {
        foreach (var bar in Named)
        {
            if (bar != this && attacker?.OwnerPlayer is { } foe && bar._unit!.Entity.OwnerPlayer == foe)
                bar._attackerUntil = Clock.Time + AttackerMarkSeconds;
        }
    }

    private void ShowFight()
    {
        if (_gained.IsOn(GainedNode))
            GainedNode.LocalPosition = LostNode.LocalPosition + (_lost.IsOn(LostNode) ? NumberOffset : Vector3.Zero);
        if (FoeNode)
            FoeNode.SetActive(Clock.Time < _attackerUntil);
    }

    private struct Sum
    {
        private FloatText? _text;
        private long _amount;
        private double _since;
        private double _last;

        public readonly bool IsFresh => Clock.RealTime < _last + Fresh;

        /// <summary>Checks the parent, because a number that has faded out was returned to its pool and may be in use elsewhere.</summary>
        public readonly bool IsOn(SceneNode place) => _text && _text.SceneNode.Parent == place;

        public void Add(SceneNode place, string template, long amount, bool replaceTemplate)
        {
            var isShown = IsOn(place);
            var isContinued = isShown && Clock.RealTime < _since + Moment;
            if (!isContinued)
                (_amount, _since) = (0, Clock.RealTime);
            _amount += amount;
            _last = Clock.RealTime;
            var text = Utility.ToCachedString(_amount);
            if (isContinued && !replaceTemplate)
            {
                _text!.Grow(text);
                return;
            }

            if (isShown)
                _text!.Destroy(usePool: true);
            _text = FloatText.Begin(template, text, place, Vector3.Zero);
            if (!_text)
                return;
            _text.SceneNode.SetLayer(Layers.Default);
            if (GameStuff.LockPlayer == null)
                _text.SceneNode.LocalScale = new(OthersScale);
        }

        /// <summary>Leaves the number in the scene, so that it can still be read after the unit has gone.</summary>
        public void Detach(SceneNode place)
        {
            if (IsOn(place))
                _text!.SceneNode.SetParent(null, keepWorld: true);
            this = default;
        }
    }
}
