/*
 * The settings type of ComBaseUnit, which adds nothing to ResMetaGameUnit.
 */
namespace Skirmish.Battle;

public class BaseUnitMeta : ResMetaGameUnit;
