namespace Quor_Common;

/// <summary>The picture of a hidden-object scene that can be looked at more closely.</summary>
public sealed class QuorHGScrollRect : PinchZoomView;
