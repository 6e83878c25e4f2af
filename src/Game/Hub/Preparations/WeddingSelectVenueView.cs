namespace Game.Hub;

public sealed class WeddingSelectVenueView : WeddingSelectView;
