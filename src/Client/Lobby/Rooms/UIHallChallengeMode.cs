namespace Skirmish.Client;

[ResourceConfig("UI/Hall/UIHallChallengeMode")]
public sealed class UIHallChallengeMode : UIMenu<UIHallChallengeMode>;
