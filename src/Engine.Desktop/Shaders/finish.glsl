void main() {
    vec4 seen = surface();
    result = vec4(seen.rgb * seen.a, seen.a);
}
