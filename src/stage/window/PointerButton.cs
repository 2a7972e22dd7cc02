namespace Stage;

public enum PointerButton
{
    Left,
    Middle,
    Right,
    Back,
    Forward,
}
