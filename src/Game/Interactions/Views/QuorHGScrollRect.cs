namespace Quor_Common;

/// <summary>The picture of a hidden-object game, which the player can zoom.</summary>
public sealed class QuorHGScrollRect : PinchZoomView;
