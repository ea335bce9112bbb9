namespace Skirmish.Foundation;

// The collider's pairs after the last update, from the newest to the oldest.
public sealed partial class SimCollider
{
    public CollisionInfo? CollisionList;

    /// <summary>Returns true if both camps target each other, and one of the colliders detects the other's layer.</summary>
    public bool NeedCheck(SimCollider other) =>
        NeedCheck(other.CampMask, other.TargetCampMask, other.Mask, other.TargetMask);

    internal bool NeedCheck(uint campMask, uint targetCampMask, uint mask, uint targetMask) =>
        (CampMask & targetCampMask) != 0 && (campMask & TargetCampMask) != 0
        && ((Mask & targetMask) != 0 || (mask & TargetMask) != 0);

    /// <summary>Returns true if the collider would push, or be pushed by, another one with these camps and layers.</summary>
    public bool CanCollision(uint campMask, uint targetCampMask, uint cmask, uint targetCMask) =>
        (targetCampMask & CampMask) != 0 && (campMask & TargetCampMask) != 0
        && ((targetCMask & CMask) != 0 || (cmask & TargetCMask) != 0);

    internal bool TestGridOverlap(SimCollider other) =>
        GridMinX < other.GridMaxX && GridMinY < other.GridMaxY && other.GridMinX < GridMaxX && other.GridMinY < GridMaxY;

    /// <summary>Returns true if a collider on these layers touches this one, even if its layer is not detected.</summary>
    public bool HasContract(uint mask)
    {
        foreach (var contact in CollisionList)
            if (contact.Pair.InCollision && (mask & contact.Other.Mask) != 0)
                return true;
        return false;
    }

    public bool CheckContract(SimCollider? collider)
    {
        foreach (var contact in CollisionList)
            if (contact.Pair.InCollision && contact.Other == collider)
                return true;
        return false;
    }

    public bool HasContactColliders() => GetContactColliders().MoveNext();

    /// <summary>Touching colliders on layers that this one detects.</summary>
    public Contacts GetContactColliders() => new(this, ContactSide.Detected);

    /// <summary>Touching colliders that detect this one's layer.</summary>
    public Contacts GetInvertContactColliders() => new(this, ContactSide.Detecting);

    // The same for owners of type T. Other owners are skipped.

    public Contacts<T> GetContactObjects<T>() where T : class => new(GetContactColliders());

    public Contacts<T> GetInvertContactObjects<T>() where T : class => new(GetInvertContactColliders());

    public Contacts<T> GetInvertContactObjects<T>(uint mask) where T : class => new(new(this, ContactSide.Detecting, mask));

    /// <summary>All owners in a shared grid cell that are on a detected layer, whether they touch or not.</summary>
    public Contacts<T> GetRobustContactObjects<T>() where T : class => new(new(this, ContactSide.Near));

    public T? GetContactObject<T>(Predicate<T>? checker = null) where T : class => First(GetContactObjects<T>(), checker);

    public T? GetInvertContactObject<T>(Predicate<T>? checker = null) where T : class =>
        First(GetInvertContactObjects<T>(), checker);

    private static T? First<T>(Contacts<T> contacts, Predicate<T>? checker) where T : class
    {
        foreach (var obj in contacts)
            if (checker.Accepts(obj))
                return obj;
        return null;
    }

    /// <summary>If distances are equal, the newest pair wins.</summary>
    public T? FindNearestInvertContactObject<T>(uint mask, Predicate<T>? filter = null) where T : class
    {
        T? nearest = null;
        var best = long.MaxValue;
        foreach (var other in new Contacts(this, ContactSide.Detecting, mask))
        {
            if (other.UserData is not T obj)
                continue;

            var distance = other.Pos.FastDistance(Pos);
            if (distance < best && filter.Accepts(obj))
                (nearest, best) = (obj, distance);
        }

        return nearest;
    }

    internal enum ContactSide
    {
        /// <summary>Touching, and on a detected layer.</summary>
        Detected,

        /// <summary>Touching, and detects this collider's layer.</summary>
        Detecting,

        /// <summary>In a shared grid cell, and on a detected layer.</summary>
        Near,
    }

    private bool Matches(CollisionInfo contact, ContactSide side) => side switch
    {
        ContactSide.Detected => contact.Pair.InCollision && (TargetMask & contact.Other.Mask) != 0,
        ContactSide.Detecting => contact.Pair.InCollision && (Mask & contact.Other.TargetMask) != 0,
        _ => (TargetMask & contact.Other.Mask) != 0,
    };

    /// <summary>Enumerates touching colliders without allocations.</summary>
    public struct Contacts
    {
        private readonly SimCollider _self;
        private readonly ContactSide _side;
        private readonly uint? _layers;
        private LinkEnumerator<CollisionInfo> _contacts;

        internal Contacts(SimCollider self, ContactSide side, uint? layers = null)
        {
            _self = self;
            _side = side;
            _layers = layers;
            _contacts = self.CollisionList.GetEnumerator();
        }

        public readonly SimCollider Current => _contacts.Current.Other;

        public readonly Contacts GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_contacts.MoveNext())
                if (_self.Matches(_contacts.Current, _side) && (_layers is not { } layers || (Current.Mask & layers) != 0))
                    return true;
            return false;
        }
    }

    /// <summary>Enumerates the owners of type T of touching colliders.</summary>
    public struct Contacts<T> where T : class
    {
        private Contacts _colliders;

        internal Contacts(Contacts colliders) => _colliders = colliders;

        public T Current { get; private set; } = null!;

        public readonly Contacts<T> GetEnumerator() => this;

        public bool MoveNext()
        {
            while (_colliders.MoveNext())
            {
                if (_colliders.Current.UserData is not T owner)
                    continue;

                Current = owner;
                return true;
            }

            return false;
        }
    }
}
