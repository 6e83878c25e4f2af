namespace Engine;

public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InSine, OutSine, InOutSine,
    InQuart, OutQuart, InOutQuart,
    OutElastic,
}
