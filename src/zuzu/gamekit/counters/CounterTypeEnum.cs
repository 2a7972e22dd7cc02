/*
 * Decides which of a counter's two amounts is loaded, saved, reset and normalised.
 */
namespace Zuzu;

public enum CounterTypeEnum
{
    Int = 0,
    Float = 1,
}
