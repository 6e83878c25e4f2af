void main() {
    result = unlit();
}
