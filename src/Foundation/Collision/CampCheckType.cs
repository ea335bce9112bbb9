namespace Skirmish.Foundation;

/// <summary>Which camps (teams) a search or a collider targets. In masks, each camp is one bit.</summary>
[Flags]
public enum CampCheckType
{
    SelfCamp = 1,
    EnemyCamp = 2,
    All = SelfCamp | EnemyCamp,
}

public static class CampCheckTypeExtension
{
    extension(CampCheckType cct)
    {
        /// <summary>The camps targeted by a member of the camp <paramref name="campMask"/>.</summary>
        public uint GetTargetCampMask(uint campMask)
        {
            var self = (cct & CampCheckType.SelfCamp) != 0 ? campMask : 0;
            var enemy = (cct & CampCheckType.EnemyCamp) != 0 ? ~campMask : 0;
            return self | enemy;
        }
    }
}
