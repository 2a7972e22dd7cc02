namespace Stage;

/// <summary>
/// For the cards of a list: while the object only slides, grows or turns as a whole, it is drawn with all below it as one picture that is kept.
/// What has an order of its own is not in that picture. Does nothing in a world.
/// </summary>
public sealed class OnePicture : Component;
