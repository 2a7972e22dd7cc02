/*
 * Three fixed states in rising order: closed, open, finished.
 */
namespace Zuzu;

public enum Part_State
{
    Close = 0,
    Open = 1,
    Finish = 2,
}
