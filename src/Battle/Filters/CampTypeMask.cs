/*
 * Relations that TfCamp accepts, as combinable bits: AllCamp is 1 + 2 + 4 = 7.
 */
namespace Skirmish.Battle;

[Flags]
public enum CampTypeMask
{
    None = 0,
    Self = 1,
    FriendCamp = 2,
    EnemyCamp = 4,
    AllCamp = 7,
}
