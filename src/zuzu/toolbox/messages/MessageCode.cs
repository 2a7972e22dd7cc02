/*
 * Keys of the MessageDispatcher's bags; None is treated like the others.
 */
namespace Zuzu;

public enum MessageCode
{
    None,
    Test,
}
