namespace Skirmish.Battle;

public class TalentActionRes : KindRes<TalentAction>;
